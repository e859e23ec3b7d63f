/*
 * Starts a headless game on a device with a chosen language and checks which words
 * LocalizationController then gives out. Start turns the Words array into the game's localization
 * asset and writes the saved choice before the game runs, because the language is settled from
 * those two. The tests then read texts, change the language and look at labels, the log and the
 * preferences. The controller is called statically, so each test disposes its game with using.
 */
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Texts;

public sealed class LanguageTests
{
    /// <summary>
    /// The gaps matter: "full" has words in three languages, and its German text asks for two
    /// values where the tests pass one or none.
    /// </summary>
    private static readonly LocalizationData[] Words =
    [
        new()
        {
            ItemID = "barn",
            ENText = "Barn",
            RUText = "Амбар",
            GrText = "Scheune",
            FrText = "Grange",
            EsText = "Granero",
            PtText = "Celeiro",
        },
        new()
        {
            ItemID = "full",
            ENText = "Full: {0}",
            RUText = "Занято: {0}",
            GrText = "Voll: {0} {1}",
        },
    ];

    /// <summary>
    /// A saved name wins whatever its case: "RUSSIAN" beats a French device and is written back as
    /// "russian". Without a usable choice the device decides, and "ja", which has no column, ends
    /// in English. "7" is tried because .NET's enum parsing also accepts digits, which must not
    /// pass for a language.
    /// </summary>
    [Theory]
    [InlineData("uk", null, "Амбар", "russian")]
    [InlineData("pt-BR", null, "Celeiro", "portuguese")]
    [InlineData("ja", null, "Barn", "english")]
    [InlineData("fr", "RUSSIAN", "Амбар", "russian")]
    [InlineData("fr", "klingon", "Grange", "french")]
    [InlineData("fr", "7", "Grange", "french")]
    public void TheLanguageComesFromTheLastChoiceOrTheDevice(
        string device,
        string? saved,
        string text,
        string savedAfter
    )
    {
        using var game = Start(device, saved);
        Assert.Equal(text, LocalizationController.Localize("  barn "));
        Assert.Equal(savedAfter, game.Device.Preferences.Read("savedLanguage"));
    }

    [Fact]
    public void WhoWaitsIsToldOfEveryChange()
    {
        using var game = Start("en");
        int calls = 0;
        LocalizationController.LocalizeOnDataLoaded(() =>
        {
            // The first call goes through and the second throws, so the failure falls in the
            // change to Russian.
            if (++calls > 1)
                throw new InvalidOperationException("its view is gone");
        });
        var label = new Rect("Title").Add(new Label());
        label.Node.Add(new TextLocalizationComponent("full") { Params = [3] });
        Assert.Equal("Full: 3", label.Text);
        LocalizationController.SetCurrentLanguage(CurrentLanguage.Russian);
        Assert.Equal("Занято: 3", label.Text); // though the one before it failed
        Assert.Equal("its view is gone", Assert.Single(game.Lines, line => line.Level >= LogLevel.Error).Text);
        // Reset drops those who wait: the label stays Russian after the next change and the count
        // stays at 2.
        LocalizationController.Reset();
        LocalizationController.SetCurrentLanguage(CurrentLanguage.English);
        Assert.Equal(("Занято: 3", 2), (label.Text, calls));
    }

    [Fact]
    public void WhatCannotBeWrittenShowsItsKey()
    {
        // German is needed here: one value can't fill "{0} {1}", so the trimmed key comes back,
        // while without values the text is returned unformatted.
        using var game = Start("de");
        Assert.Equal("full", LocalizationController.Localize(" full", 3));
        Assert.Equal("Voll: {0} {1}", LocalizationController.Localize("full"));
        Assert.Equal("nothing.UI", LocalizationController.Localize("  nothing.UI"));
        Assert.Null(LocalizationController.Localize(null));
    }

    private static Headless Start(string device, string? saved = null)
    {
        var preferences = new LocalPreferences();
        // Null stands for a player who has not chosen yet.
        preferences.Write("savedLanguage", saved);
        var file = new LocalizationGameData();
        file.SetDataForType(Words);
        return new(
            () =>
            {
                Assets.Add("Data/localizationData", () => Nrbf.Write(file));
                Scenes.Define(0, "Empty", () => { });
            },
            new Device { Language = device, Preferences = preferences }
        );
    }
}
