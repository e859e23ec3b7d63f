/*
 * Wraps text by counting characters, with each icon tag taken as a fixed width. Tokens cuts the
 * text into words and tags, and Break appends them one by one, tracking the length of the current
 * line and where the previous token began. That position lets it take back a word already written
 * when the icon after it no longer fits.
 */
using System.Text;

namespace Game;

/// <summary>Breaks a bubble's text into lines of a counted width.</summary>
public static class BubbleLayout
{
    public const int DefaultWidth = 27;
    private const string LineBreak = "<br>";
    private const string Space = "<sp>";
    private const string SpriteTag = "<sprite";
    private const int TagWidth = 3;
    private const int BlanksAfterTag = 5;
    private const int BlanksAfterFirstTag = 4;

    public static string Break(string text, int width = DefaultWidth)
    {
        var tokens = Tokens(text);
        var result = new StringBuilder();
        int length = 0;
        int previousStart = 0;
        for (int i = 0; i < tokens.Count; i++)
        {
            string token = tokens[i];
            int start = result.Length;
            if (token == LineBreak)
            {
                result.Append(LineBreak);
                length = 0;
                start = result.Length;
            }
            else if (token == Space)
            {
                result.Append(' ');
                // Runs of blanks are lost in Tokens, so an extra blank survives only as this
                // token.
                length++;
            }
            else if (length + WidthOf(token) < width)
            {
                // The blank before a word is not part of the test above: at length 21 a word of 5
                // passes, as 26 is below 27, and the line becomes 27 long.
                int before = IsTag(token) || i == 0 || token == "." ? 0 : 1;
                int after = IsTag(token) ? BlanksAfterTag : 0;
                result.Append(' ', before).Append(token).Append(' ', after);
                length += before + WidthOf(token) + after;
                start += before;
            }
            else
            {
                // an icon takes the word before it along
                string moved = "";
                if (IsTag(token) && i >= 2 && (tokens[i - 1] == Space || !IsTag(tokens[i - 1])))
                {
                    // Example at width 27: the line is 25 long and ends in "cost", and an icon
                    // needs 3. "cost" is cut off and written again after the break, and the new
                    // length is 4 + 3 + 4 = 11.
                    result.Length = previousStart;
                    moved = tokens[i - 1] == Space ? "" : tokens[i - 1];
                }
                int after = IsTag(token) ? BlanksAfterFirstTag : 0;
                start = result.Append(LineBreak).Append(moved).Length;
                result.Append(token).Append(' ', after);
                length = moved.Length + WidthOf(token) + after;
            }
            previousStart = start;
        }
        return result.ToString();
    }

    private static bool IsTag(string token) => token.StartsWith('<') && token.EndsWith('>');

    private static int WidthOf(string token) => IsTag(token) ? TagWidth : token.Length;

    /// <summary>The words, and icons whose tag has a blank in it.</summary>
    private static List<string> Tokens(string text)
    {
        string[] pieces = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var tokens = new List<string>();
        for (int i = 0; i < pieces.Length; i++)
        {
            string piece = pieces[i];
            // A sprite tag with a blank inside arrives as two pieces; the first is held back here
            // and joined to the second on the next round.
            if (IsSprite(piece) && !piece.EndsWith('>'))
                continue;
            bool endsSprite = i > 0 && piece.EndsWith('>') && !piece.StartsWith('<') && IsSprite(pieces[i - 1]);
            tokens.Add(endsSprite ? pieces[i - 1] + " " + piece : piece);
        }
        return tokens;
    }

    private static bool IsSprite(string piece) => piece.StartsWith(SpriteTag, StringComparison.Ordinal);
}
