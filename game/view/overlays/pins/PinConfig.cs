namespace Tuppets.View;

/// <summary>What a pin shows and how it behaves.</summary>
public class PinConfig(string pinType, PinBaseType pinBaseType, float lifeTime)
{
    public PinBaseType PinBaseType = pinBaseType;

    /// <summary>One of a lower depth waits until the visible one is gone, any other takes its place.</summary>
    public int Depth = 1;

    /// <summary>Seconds until it goes by itself.</summary>
    public float LifeTime = lifeTime;

    /// <summary>Counts only for pins that are shown beyond the screen too: whether they are seen while their entity is.</summary>
    public bool ShowOnScreen = true;

    /// <summary>Stays at the edge of the screen while its entity lies beyond it.</summary>
    public bool ShowOffSceen;

    public bool RemoveOnClick = true;

    /// <summary>What tells it from other pins, and the text of a text pin.</summary>
    public string PinType = pinType;

    public string IconName = pinType;

    public IPinProvider? PinProvider;

    /// <summary>Shows it over the first villager too who works there.</summary>
    public bool SpawnPinsForAssignedEmployees;

    /// <summary>It can wait: where pins crowd, it is seen once there is room.</summary>
    public bool GivesWay;

    public int OffsetX;

    public int OffsetY;

    public bool ShowInForeignPark;

    /// <summary>A tap on it also selects the villagers behind it.</summary>
    public bool EmployeesOverridePin;

    /// <summary>A tap on it leads to its entity if that is out of sight, and otherwise is one on that place.</summary>
    public bool StandsForEntity;

    /// <summary>The icon throbs.</summary>
    public bool PunchEffect;

    public string ClickSound = "pin_click";

    /// <summary>Offsets, sound, and what concerns villagers and other parks start anew.</summary>
    public PinConfig GetCopy() => new(PinType, PinBaseType, LifeTime)
    {
        Depth = Depth,
        IconName = IconName,
        ShowOffSceen = ShowOffSceen,
        ShowOnScreen = ShowOnScreen,
        RemoveOnClick = RemoveOnClick,
        PinProvider = PinProvider,
        SpawnPinsForAssignedEmployees = SpawnPinsForAssignedEmployees,
    };

    internal bool IsSameAs(PinConfig other) => PinBaseType == other.PinBaseType && PinType == other.PinType && IconName == other.IconName;
}
