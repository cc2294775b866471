/*
 * Lists the kinds of reward by which handlers, icons and texts are chosen; VOReward reads them
 * from JSON by name, so renaming one breaks that.
 */
namespace Tuppets.Progress;

/// <summary>The server writes the names.</summary>
public enum RewardType
{
    Premium = 0,
    Employee = 1,
    StoryTask = 2,
    UnlockObject = 3,
    EvoLevel = 4,
    Energy = 5,
    RefillEnergy = 6,
    RefillFood = 7,
    TimeChallenge = 8,
    Product = 9,
    Decoration = 10,
    Pets = 11,
    Building = 12,
    ExtraEmployee = 13,
    Bundle = 14,
    Construction = 15,
    TimeSkip = 16,
    PremiumShard = 17,
    PaintingBox = 18,
    Boost = 19,
    NoReward = 20,
}
