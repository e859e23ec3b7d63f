/*
 * Ties a factory, named by its row's FieldId, to the resource it yields.
 */
namespace Game;

public class Field(FieldData data, BaseFactoryView view, ResourceData harvestedResourceData) : BaseFactory(data.FieldId, view)
{
    public override ResourceData Resource => harvestedResourceData;
}
