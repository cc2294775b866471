namespace Tuppets.Core;

public interface IInitializable
{
    /// <summary>The phase of the start-up in which it is started.</summary>
    int PriorityNum { get; }

    InitPriority Priority { get; }

    bool IsInitialized { get; }

    void Initialize();

    void DeInitialize();

    void InitPhase(InitPriority phase);
}
