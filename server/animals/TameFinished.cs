/*
 * Ends the taming and sets the flag that AnimalEnterEnclosure asks for.
 */
namespace Tuppets.Server.Animals;

public sealed class TameFinished : AnimalCommand
{
    public override object? Run()
    {
        Finish("animal_tame");
        Target["tamed"] = true;
        return null;
    }
}
