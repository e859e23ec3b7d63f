/*
 * Ties a station's id and view to the goods it takes and makes; Resource is the made one.
 */
namespace Game;

public class Station(StationData data, BaseFactoryView view, ResourceData inResourceData, ResourceData outResourceData) : BaseFactory(data.StationId, view)
{
    public ResourceData InResourceData => inResourceData;
    public ResourceData OutResourceData => outResourceData;
    public override ResourceData Resource => outResourceData;
}
