/*
 * Keeps one table of texts and the player's language for the whole program, and looks texts up by
 * key. Localize, both ways to register and CurrentLanguage go through Load, which reads the table
 * on first use and then chooses the language. Views and callbacks share one list: each is served
 * when it registers, and again whenever SetCurrentLanguage runs, until the list is cleared.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Game;

/// <summary>A view that waits for its text.</summary>
public interface ILocalizationExpectant
{
    string LocalizationKey { get; }
    void SetData(string desiredString);
}

/// <summary>All texts by key in the player's language. Who registers is called again at every change of it.</summary>
public static class LocalizationController
{
    private const string SavedLanguage = "savedLanguage";
    private static readonly List<ExpectantData> DataExpectants = [];
    private static readonly HashSet<string> Missed = [];
    private static LocalizationDataContainer? Texts;
    private static CurrentLanguage Language;

    static LocalizationController() =>
        Host.Fresh(() =>
        {
            DataExpectants.Clear();
            Missed.Clear();
            Texts = null;
        });

    /// <summary>A waiting view with the key and values it had when it registered, or a call.</summary>
    private readonly record struct ExpectantData(
        ILocalizationExpectant? Expectant,
        string Key,
        object?[]? Parameters,
        Action? Action
    );

    /// <summary>
    /// Loads first, since before the first load the field is 0, which is no member of the enum.
    /// </summary>
    public static CurrentLanguage CurrentLanguage
    {
        get
        {
            Load();
            return Language;
        }
    }

    [return: NotNullIfNotNull(nameof(id))]
    public static string? Localize(string? id, params object?[]? parameters) => GetStringByKey(id, Load(), parameters);

    public static void LocalizeOnDataLoaded(Action? callback)
    {
        // Must come before Add: a first load calls all who are registered, so this callback would
        // run twice.
        Load();
        DataExpectants.Add(new(null, "", null, callback));
        callback?.Invoke();
    }

    public static void LocalizeOnDataLoaded(ILocalizationExpectant caller, object?[]? parameters)
    {
        Load();
        // The key is read here, and a view that changes its LocalizationKey later is still served
        // by the old one.
        DataExpectants.Add(new(caller, caller.LocalizationKey, parameters, null));
        caller.SetData(Localize(caller.LocalizationKey, parameters));
    }

    /// <summary>Takes the language that was chosen last, else the device's.</summary>
    public static void DetermineCurrentLanguage()
    {
        var saved = Device.Current.Preferences.Read(SavedLanguage);
        Log.Notice(string.IsNullOrEmpty(saved) ? "Language ID isn't chosen yet" : "Loaded language ID: " + saved);
        // Names are saved in lower case, so case is ignored. TryParse also takes numbers: "30"
        // gives Russian, while "99" parses to a value without a name, which IsDefined turns away
        // in favour of the device's language.
        SetCurrentLanguage(
            Enum.TryParse<CurrentLanguage>(saved, true, out var language) && Enum.IsDefined(language)
                ? language
                : LanguageInfo.OfDevice(Device.Current.Language).Id
        );
    }

    public static void SetCurrentLanguage(CurrentLanguage currentLanguage)
    {
        Load();
        Language = currentLanguage;
        if (!Device.Current.KnowsRegion)
            Device.Current.Numbers.NumberDecimalSeparator = currentLanguage == CurrentLanguage.English ? "." : ",";
        string name = currentLanguage.ToString().ToLowerInvariant();
        // Written even when the language came from the device, so the next start finds it as the
        // saved one.
        Device.Current.Preferences.Write(SavedLanguage, name);
        Device.Current.Preferences.Flush();
        Log.Info("Saved language ID: " + name);
        // A copy, since a waiter may register others or call Reset, and the list must not change
        // under the loop. Language is already set, so who registers meanwhile gets the new texts
        // at once.
        foreach (var waiter in DataExpectants.ToArray())
        {
            try
            {
                waiter.Action?.Invoke();
                waiter.Expectant?.SetData(Localize(waiter.Key, waiter.Parameters));
            }
            catch (Exception failure)
            {
                Log.Error(failure.Message); // the others still get their texts
            }
        }
    }

    /// <summary>Forgets all who wait: their scene is gone.</summary>
    public static void Reset() => DataExpectants.Clear();

    /// <summary>A missing text, and one that the values don't fit, shows its key.</summary>
    [return: NotNullIfNotNull(nameof(key))]
    public static string? GetStringByKey(string? key, LocalizationDataContainer? container, object?[]? parameters)
    {
        if (key is null)
            return null;
        if (container is null)
        {
            Log.Error("Data not provided for localization");
            return key;
        }
        string id = key.Trim();
        if (!container.Texts.ContainsKey(id))
            return Missing(id, "No text for ");
        string? text = LanguageInfo.Of(Language).Words(container.Texts[id]);
        // Without values the text isn't formatted, so its braces stay; a null text gives "" here
        // and isn't logged.
        if (parameters is not { Length: > 0 })
            return text ?? "";
        if (text is null)
            return Missing(id, "No text for ");
        try
        {
            return string.Format(ValueFormat.Only, text, parameters);
        }
        catch (FormatException)
        {
            return Missing(id, "Other values than the text has places for: ");
        }
    }

    /// <summary>Said once for each key, since views ask again and again.</summary>
    private static string Missing(string id, string fault)
    {
        // One set serves both faults and outlasts a change of language, so a key is logged only
        // the first time.
        if (id != "" && Missed.Add(id))
            Log.Error(fault + id);
        return id;
    }

    private static LocalizationDataContainer Load()
    {
        if (Texts is not null)
            return Texts;
        Texts = GameDataBase
            .LoadFromResources<LocalizationGameData>(GameDataBase.LocalizationDataName)
            .PrepareContainer<LocalizationDataContainer>();
        // Texts must be set by now: SetCurrentLanguage calls Load again, which would otherwise
        // recurse without end.
        DetermineCurrentLanguage();
        return Texts;
    }
}
