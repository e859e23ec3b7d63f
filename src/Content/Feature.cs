namespace Content;

/// <summary>All that one subject brings to be seen. It lives in a folder of its own, and edits nobody else's lists.</summary>
public abstract class Feature
{
    /// <summary>Its windows in the main scene, in the order in which they are prepared.</summary>
    public virtual IEnumerable<MainWindow> Windows => [];

    /// <summary>Its round buttons on the main screen.</summary>
    public virtual IEnumerable<HudRow> Buttons => [];

    /// <summary>Its part of the rewards' catalogue: the id that a reward has in the rules, and the path of its picture.</summary>
    public virtual IEnumerable<(string Id, string Path)> RewardPictures => [];

    /// <summary>Every asset that its rules ask for by path; a test loads them all.</summary>
    public virtual IEnumerable<(string Path, Type Type)> RequiredAssets => [];

    /// <summary>Registers its assets and gallery pieces.</summary>
    public virtual void Add() { }

    /// <summary>Puts its stages and cameras into the main scene.</summary>
    public virtual void BuildStages() { }

    /// <summary>Puts on the main screen what is neither a window nor a round button.</summary>
    public virtual void BuildScreen(MainScreen screen) { }
}
