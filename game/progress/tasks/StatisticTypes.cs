namespace Tuppets.Progress;

/// <summary>What is counted: these words by themselves, or behind the id of what it was done with.</summary>
public static class StatisticTypes
{
    public const string UNKNOWN = "unknown";
    public const string TYPE_BUILT = "_built";
    public const string TYPE_PRODUCE = "_produced";
    public const string TYPE_COLLECT = "_collected";
    public const string TYPE_RESEARCH = "_researched";
    public const string TYPE_PRAY = "prayed";
    public const string TYPE_UPGRADE = "_upgraded";
    public const string TYPE_BABIES_BORN = "babies_born";
    public const string TYPE_ENTER_ENCLOSURE = "_enter_enclosure";
}
