namespace Tuppets.Villagers;

/// <summary>A way to do a job: quicker, or with more to show for it.</summary>
public interface IWorkingOption
{
    /// <summary>From 1.</summary>
    int Option { get; }

    /// <summary>Multiplies what the work yields.</summary>
    float ResultFactor { get; }

    /// <summary>Seconds of the whole job.</summary>
    int Duration { get; }

    /// <summary>Crystals; 0: free.</summary>
    int Premuim { get; set; }
}
