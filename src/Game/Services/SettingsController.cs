/*
 * Writes a copy of the saved game and then opens a letter to support that names its path. Init
 * connects the settings button and has the texts built when the localisation is loaded.
 * OpenSupportEmailForm collects what the letter needs and hands the slow part to a worker, whose
 * failure, if any, goes to WarnOf. When the copy fails, no mail program is opened.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Engine;

namespace Game;

/// <summary>Writes to those who help: a letter that says where a copy of the saved game lies.</summary>
public sealed partial class SettingsController : IGetControllers, IInit, ISendSupportEmail
{
    /// <summary>Where letters go.</summary>
    public const string SupportAddress = "help@haulwick-brindles.example";
    private const string SaveFileName = "saveHW_dump";
    private static readonly string Extension = ".data";
    private static readonly Lock Dumping = new();
    private static readonly string Line = new('-', 44);

    /// <summary>
    /// Read while the object is built, so Device.Current must be ready by then.
    /// </summary>
    private readonly string _saveDumpFolder = Path.Combine(Device.Current.Folder, "Documents");
    private SettingsWindow? _view;
    private IDataBase _database = null!;
    private string _subject = "";
    private string _subjectRateUs = "";
    private string _body = "";

    [GeneratedRegex(@"[\.\:\/\s]")]
    private static partial Regex PatternForSaveDumpCleaning { get; }

    public void GetControllers(IGetController getHolder)
    {
        _view = ViewHolder.GetView<SettingsWindow>();
        _database = getHolder.Require<IDataBase>();
    }

    public void Init()
    {
        _view?.SetSupportButtonCallback(() => OpenSupportEmailForm(false));
        LocalizationController.LocalizeOnDataLoaded(UpdateTexts);
    }

    /// <summary>A worker writes the copy and then starts the mail program, so that no frame waits for either.</summary>
    public void OpenSupportEmailForm(bool isRateUs)
    {
        var device = Device.Current;
        string stamp = device.Clock.Utc.ToString("yyyy-MM-dd_HH-mm-ss", CultureInfo.InvariantCulture);
        // The stamp holds only digits, dashes and underscores, which the pattern leaves alone; it
        // takes out dots, colons, slashes and white space.
        string name = PatternForSaveDumpCleaning.Replace(SaveFileName + "_" + stamp, "");
        // Subject and body are put into locals here, because UpdateTexts may replace the fields
        // while the worker runs.
        string subject = isRateUs ? _subjectRateUs : _subject;
        string body = $"{_body}({device.VersionCode})\r\n{Line}";
        // Prepared on the calling thread; the function it returns is called on the worker and
        // yields the bytes.
        var zip = _database.PrepareSaveZip();
        MainThread.Work(Send, WarnOf);

        Exception? Send()
        {
            // Only failures of file access are returned as a value; any other exception leaves
            // Send.
            try
            {
                WriteDump(name, zip());
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                return failure;
            }
            device.Shell.OpenMail(SupportAddress, subject, body, () => _view?.TellAddress(SupportAddress));
            return null;
        }
    }

    private static void WarnOf(Exception? failure)
    {
        if (failure is not null)
            Log.Warning("No letter, since the saved game could not be copied: " + failure.Message);
    }

    private void WriteDump(string name, byte[] dump)
    {
        lock (Dumping) // two quick clicks write the same files
        {
            Directory.CreateDirectory(_saveDumpFolder);
            // The stamped copies pile up beside each other, while the one with the fixed name is
            // overwritten each time. The letter needs the fixed name, because its text is built
            // before any stamp exists.
            File.WriteAllBytes(Path.Combine(_saveDumpFolder, name + Extension), dump);
            File.WriteAllBytes(Path.Combine(_saveDumpFolder, SaveFileName + Extension), dump); // the one that the letter names
        }
    }

    private void UpdateTexts()
    {
        _subject = LocalizationController.Localize("supportrequest.emailhead");
        _subjectRateUs = LocalizationController.Localize("head.support.mail");
        // Ends with the version, so that OpenSupportEmailForm can add the version code in brackets
        // right behind it.
        _body =
            LocalizationController.Localize(
                "supportrequest.emailbody",
                Path.Combine(_saveDumpFolder, SaveFileName + Extension)
            )
            + $"\r\n{Line}\r\nDevice-Type: {Device.Current.Model}\r\nDevice-OS: {Device.Current.About}\r\nBuild: {Device.Current.Version}";
    }
}
