namespace Game;

/// <summary>Borrows a car from the fleet, or hands it back.</summary>
public sealed class ConvertTutorialCarCommand(Action finished, IGetTutorialCar lender, BaseCar? car, bool toRegular)
    : CommandBase(finished)
{
    public override void StartCommand()
    {
        if (car is not null)
            lender.ConvertTutorialCar(car, toRegular);
        Finish();
    }
}
