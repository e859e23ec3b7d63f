namespace Game;

/// <summary>Fields: who may harvest or water which.</summary>
public interface IFieldController : IFactory
{
    Field? GetField(string fieldId);

    /// <summary>Without a car: the field to which a new one would be sent.</summary>
    Field? GetFieldForHarvesting(BaseCar? car);
    Field? GetFieldForWatering(BaseCar? car);
    void SetPurchased(Field field);
    void SetUnlocked(Field field);
    void EquipFromSave(BaseCar car, string[]? attachmentsIds);
    void FillAllFields();
    bool CanBoostWateringFields(float condition);
    void EnableFastGrow(bool value);
    bool IsFieldPurchased(ResourceType resourceType);
    event Action OnFieldWatered;
    event Action OnHarvested;
}
