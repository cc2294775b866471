using Tuppets.Core;

namespace Tuppets.Progress;

public enum SpellType
{
    /// <summary>Lightning.</summary>
    Default = 0,
    Love = 1,
}

public static class ManaSpells
{
    /// <summary>What has to be unlocked for the spell.</summary>
    public static string GetObjectId(SpellType spell) => spell switch
    {
        SpellType.Default => "default",
        SpellType.Love => "spell_love",
        _ => "",
    };
}

/// <summary>The player holds a spell; the energy widget shows which.</summary>
public interface ISpellInputMode : IInputMode
{
    SpellType Spell { get; }
}
