/*
 * Start-up phases in ascending order; an InitializableService belongs to Init unless it overrides
 * Priority.
 */
namespace Tuppets.Core;

public enum InitPriority
{
    PreInit = 1,
    Init = 2,
    PostInit = 3,
    Done = 4,
}
