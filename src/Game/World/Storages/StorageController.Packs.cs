namespace Game;

/// <summary>How full the storages are, and goods that come from no car.</summary>
public sealed partial class StorageController
{
    /// <summary>Whether some pallet of a line that is bought is no fuller than that share.</summary>
    public bool CheckFreeSpace(string storageId, float condition)
    {
        var pallets = GetStorage(storageId)!.Pallets;
        for (int i = 0; i < pallets.Count; i++) // boosters ask in every frame, and an enumerator would be garbage
        {
            if (IsLineBought(pallets[i]) && pallets[i].GetFreeSpacePercent <= condition)
                return true;
        }
        return false;
    }

    /// <summary>Not a number where nothing counts, so that it reaches no threshold.</summary>
    public float GetTotalStorageLoadPercent(string storageId, bool onlyAvailablePallets)
    {
        float sum = 0f;
        int count = 0;
        var pallets = GetStorage(storageId)!.Pallets;
        for (int i = 0; i < pallets.Count; i++)
        {
            if (onlyAvailablePallets && !IsLineBought(pallets[i]))
                continue;
            sum += pallets[i].GetFreeSpacePercent;
            count++;
        }
        return Math.Clamp(sum / count, 0, 1);
    }

    /// <summary>
    /// A share of each pallet's capacity falls from the sky, wherever the pallet is no fuller than the condition.
    /// </summary>
    public void AddProductPack(string storageId, float mod, float condition)
    {
        var storage = GetStorage(storageId)!;
        foreach (var pallet in storage.Pallets)
        {
            if (!IsLineBought(pallet) || pallet.GetFreeSpacePercent > condition)
                continue;
            int count = Math.Min(pallet.GetFreeSpace, (int)MathF.Floor(pallet.MaxCount * mod));
            if (count > 0)
                storage.AirDropResource(pallet.ResourceData, Make(pallet, count));
        }
        Save(); // together with what was given for it
    }

    public void AddProductPackMax(string storageId)
    {
        var storage = GetStorage(storageId)!;
        foreach (var pallet in storage.Pallets)
        {
            if (!IsLineBought(pallet))
                continue;
            foreach (var unit in Make(pallet, Math.Max(0, pallet.GetFreeSpace)))
                storage.TryGive(unit, pallet.ResourceData, out _, withAudio: false);
        }
    }

    public void RemoveProductsFromStorage(string storageId)
    {
        foreach (var pallet in GetStorage(storageId)!.Pallets)
        {
            if (IsLineBought(pallet))
                RemoveFromStorage(storageId, pallet.ResourceData, pallet.Count());
        }
    }

    private bool IsLineBought(Pallet pallet) => _factories.IsFactoryPurchased(pallet.ResourceData);

    private Resource[] Make(Pallet pallet, int count) =>
        _factories.GetFactory(pallet.ResourceData) is not { } maker
            ? []
            :
            [
                .. Enumerable
                    .Range(0, count)
                    .Select(_ => new Resource(
                        maker.Resource.ResourceType,
                        maker.Resource.Grade,
                        maker.ID,
                        maker.CurrentLevel,
                        maker.CurrentGrowthLevel
                    )),
            ];
}
