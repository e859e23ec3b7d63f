namespace Game;

/// <summary>The lessons. Their names stand in saves and in the ids of what is said.</summary>
public enum TutorialStep
{
    None,
    Test,
    Intro,
    IntroNew,
    Fields,
    Water,
    Stock,
    Secfield,
    Station,
    GlobalMap,
    SecondMap,
    ThirdMap,
    Managers,
    ClaimTask0,
    ClaimTask1,
    ClaimTask2,
    Ads,
    PrestigeTask,
    Order,
    Reward,
    Derbygate,
    GarageOrderReward,
    Derby,
    Garage,
    DerbyDefeat,
    Tactic,
    GlobalDrop,
}
