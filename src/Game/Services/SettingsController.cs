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
    private static readonly string Line = new('-', 44);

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

    public void OpenSupportEmailForm(bool isRateUs)
    {
        try
        {
            Directory.CreateDirectory(_saveDumpFolder);
            string name =
                SaveFileName
                + "_"
                + Device.Current.Clock.Utc.ToString("yyyy-MM-dd_HH-mm-ss", CultureInfo.InvariantCulture);
            string file = Path.Combine(_saveDumpFolder, PatternForSaveDumpCleaning.Replace(name, "") + Extension);
            File.WriteAllBytes(file, _database.GetSaveZippedBytes());
            File.Copy(file, Path.Combine(_saveDumpFolder, SaveFileName + Extension), overwrite: true); // the one that the letter names
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning("No letter, since the saved game could not be copied: " + failure.Message);
            return;
        }
        Device.Current.Shell.OpenMail(
            SupportAddress,
            isRateUs ? _subjectRateUs : _subject,
            $"{_body}({Device.Current.VersionCode})\r\n{Line}"
        );
    }

    private void UpdateTexts()
    {
        _subject = LocalizationController.Localize("supportrequest.emailhead");
        _subjectRateUs = LocalizationController.Localize("head.support.mail");
        _body =
            LocalizationController.Localize(
                "supportrequest.emailbody",
                Path.Combine(_saveDumpFolder, SaveFileName + Extension)
            )
            + $"\r\n{Line}\r\nDevice-Type: {Device.Current.Model}\r\nDevice-OS: {Device.Current.About}\r\nBuild: {Device.Current.Version}";
    }
}
