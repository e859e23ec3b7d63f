namespace Game;

// What features tell one another, besides money. Each interface is one collection of the registry.

public interface IResourceUnlockedListener
{
    void OnResourceUnlocked(ResourceData resourceData);
}

public interface IStorageWorkListener
{
    void OnWorkUpdated(BaseCar car, BaseStorage storage, ResourceData resourceData, StorageWorkType workType);
}

/// <summary>The player moved to the next city: whoever saves something of the old one wipes it.</summary>
public interface IOnPrestigeChange
{
    void OnPrestigeChange();
}

public interface IOnVIPStateChange
{
    void OnVIPStateChange();
}

public interface ITutorialControl
{
    void OnTutorialStarted(TutorialStep stepState);
    void OnTutorialEnded(TutorialStep stepState);
}

/// <summary>Saves nothing while a step runs that could not be taken up again half-way.</summary>
public interface ITutorialBlockSave : ISavable
{
    bool IsSavingBlockedByTutorial { set; }
}
