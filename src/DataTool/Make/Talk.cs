namespace DataTool;

/// <summary>Who says how much in which lesson, and how each sound is played.</summary>
internal static class Talk
{
    public static void Fill(Tables t)
    {
        // Step, then the bubbles of each part: j and J are the two guides (fields and cars; orders, tasks and money), i the investor, g the head of the garage.
        (string step, string parts)[] talk =
        [
            ("IntroNew", "jJj Jj jJ jj Jj jJJ"), ("Fields", "jj j"), ("Water", "jJ j"), ("Stock", "JJ iii iJ Jj"), ("Secfield", "jj Jj j"), ("Station", "jJ jj j"),
            ("Order", "JJ"), ("Reward", "J J"), ("Ads", "JJ J"), ("Managers", "JJj J"), ("GlobalMap", "Jj"), ("SecondMap", "jJ jJ jj Jj"), ("Derbygate", "Jj J"), ("Derby", "gjg"), ("Garage", "gg"),
            ("ThirdMap", "jJ jj Jj"), ("Tactic", "gg"), ("GlobalDrop", "Jj jJ"),
        ];
        var who = new Dictionary<char, string> { ['j'] = "jack", ['J'] = "jill", ['i'] = "investor", ['g'] = "garage" };
        t.TutorialDialogueData = [.. talk.SelectMany(s => s.parts.Split(' ').SelectMany((part, p) => part.Select((c, i) => new TutorialDialogueData { DialogueId = $"{s.step}.{p + 1}.{i + 1}", CharId = who[c], Showtime = "norm" })))];

        (string kind, string triggers)[] sounds =
        [
            ("GlobalSound", "AnyButtonClick BuyButtonClick UpgradeButtonClick WindowOpen WindowClose Reward PickupPurchase TruckPurchase JeepPurchase WaterCarPurchase BoosterNitro OrderTruckArrive OrderTruckDepart"),
            ("LocalSound", "CashGain BuildTrigger CarEngineSpeedUp CarEngineSlowDown CarHarvestEggsStart CarToolEquip CarToolUnequip ResourceUnload " + string.Join(' ', t.ResourceData.Select(r => "Resource" + r.ResMaterial + "Drop").Append("ResourceSoftDrop").Distinct())),
            ("LocalAmbient", "OrderTruckIdle CarEngineLoopAmbient CarHarvestEggs CarHarvestWheat CarWaterField"), ("GlobalAmbient", "Ambiance"), ("Music", "MainMusic DerbyMusic"),
        ];
        t.SoundData = [.. sounds.SelectMany(s => s.triggers.Split(' ').Select(x => new SoundData { AudioID = x, AudioType = s.kind, Trigger = x, Delay = 0 }))];
    }
}
