/*
 * Decides whether StopInputMode calls Commit or Cancel on the ending mode.
 */
namespace Tuppets.Core;

public enum InputModeStop
{
    Cancel = 0,
    Commit = 1,
}
