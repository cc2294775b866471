using Tuppets.Villagers;

namespace Tuppets.Workshops;

public static class SlotCancellation
{
    /// <summary>Gives a job up, after a question where materials would be lost. What got finished meanwhile stays.</summary>
    public static void Cancel(this IWorkSlot slot, bool showConfirmation, Func<SlotCommand> command)
    {
        if (slot.Started && showConfirmation)
            StopQuestion.Ask(slot, Run);
        else
            Run();

        void Run()
        {
            if (slot.IsActive() && !slot.IsFinished())
                command().Execute();
        }
    }
}
