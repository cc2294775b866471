namespace Tuppets.Tests.Play;

/// <summary>What can happen to one request on its way.</summary>
public enum Trouble
{
    None,

    /// <summary>The server never hears of it, and no answer comes.</summary>
    Swallowed,

    /// <summary>The server does what it was asked for, but its answer never comes.</summary>
    Silent,

    /// <summary>The answer stops in the middle.</summary>
    Cut,

    /// <summary>Something else answers, with a page.</summary>
    NoJson,

    /// <summary>What was asked for isn't there.</summary>
    Missing,

    /// <summary>The answer comes compressed.</summary>
    Packed,

    /// <summary>The answer comes a second time, unasked.</summary>
    Twice,

    /// <summary>The answer waits until <see cref="BadLine.Release"/>.</summary>
    Late,
}
