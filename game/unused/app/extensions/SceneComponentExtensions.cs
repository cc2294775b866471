using System.Collections;
using Engine;

namespace Orvane.Extensions;

/// <summary>Calls that come later, unless the component's object is switched off before.</summary>
public static class SceneComponentExtensions
{
    /// <summary>At the end of this frame.</summary>
    public static void CallAfterOneFrame(this Component component, Action action) => component.StartRoutine(CallAfterOneFrameRoutine(action));

    public static void CallAfterOneFrame(this Component component, Delegate callable, params object?[] arguments)
        => component.CallAfterOneFrame(() => callable.DynamicInvoke(arguments));

    /// <param name="component">Runs the routine.</param>
    /// <param name="instruction">What a routine can wait for; other steps are taken to their end, one a frame.</param>
    /// <param name="callable">Called once the wait is over.</param>
    /// <param name="arguments">For the call.</param>
    public static void CallAfterInstruction(this Component component, object? instruction, Delegate callable, params object?[] arguments)
        => component.StartRoutine(CallAfterInstructionRoutine(instruction, callable, arguments));

    public static IEnumerator CallAfterOneFrameRoutine(Action action)
    {
        yield return Wait.EndOfFrame;
        action();
    }

    public static IEnumerator CallAfterInstructionRoutine(object? instruction, Delegate callable, params object?[] arguments)
    {
        if (instruction is IEnumerator steps)
        {
            while (steps.MoveNext())
                yield return null;
        }
        else
        {
            yield return instruction;
        }
        callable.DynamicInvoke(arguments);
    }
}
