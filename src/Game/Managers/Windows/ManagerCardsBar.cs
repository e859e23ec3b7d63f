using Engine;

namespace Game;

/// <summary>How many of the next level's cards a manager has. It changes colour when they are enough.</summary>
public sealed record ManagerCardsBar(Image Fill, Label Count, Colour Collecting, Colour Full)
{
    public void Show(IManager manager)
    {
        bool isFull = manager.CardsCollected >= manager.UpgradeCardCost;
        Count.Text = ManagerTexts.Cards(manager);
        Fill.Fill = isFull ? 1 : (float)manager.CardsCollected / manager.UpgradeCardCost;
        Fill.Colour = isFull ? Full : Collecting;
    }
}
