/*
 * Plays one film more than there are and checks the rotation, the news sent and what is left on
 * the stage. Play starts a film, notes its name from the preferences and waits for its end; the
 * test then compares the collected lists.
 */
using Content;
using Engine;
using Xunit;

namespace Tests.Interface;

/// <summary>The short films that play as videos.</summary>
public sealed class FilmTests() : TownTest(1)
{
    private const int Films = 8;

    [Fact]
    public void AllAreSeenBeforeOneComesAgainAndNothingStaysBehind()
    {
        ReachTown();
        Game.Run(2);
        int stages = Scenes.Shown<Stage>().Length;
        List<string> lines = [];
        List<AdNews> told = [];
        Play(lines, told);
        for (int i = 0; i < Films; i++)
            Play(lines, told);
        // Nine plays give eight names, and the ninth equals the first, so the first eight must all
        // differ.
        Assert.Equal(Films, lines.Distinct().Count());
        Assert.Equal(lines[0], lines[^1]);
        Assert.All(told, news => Assert.Equal(AdNews.Rewarded, news));
        Assert.Equal(Films + 1, told.Count);
        Assert.Equal(stages, Scenes.Shown<Stage>().Length);
        Assert.Equal(1, Clock.Scale);
    }

    private void Play(List<string> lines, List<AdNews> told)
    {
        int before = told.Count;
        VideoScreen.Play(
            "rewarded",
            notice =>
            {
                // Paid is left out, so that one film counts as one piece of news.
                if (notice.News != AdNews.Paid)
                    told.Add(notice.News);
            }
        );
        lines.Add(Device.Current.Preferences.Read("lastFilm")!);
        // After 5.9 seconds nothing may have been told; by 9.1 exactly one notice must have come.
        Game.Run(5.9);
        Assert.Equal(before, told.Count);
        Game.Run(3.2);
        Assert.Equal(before + 1, told.Count);
    }
}
