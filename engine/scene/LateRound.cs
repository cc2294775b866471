namespace Engine;

/// <summary>The rounds of LateUpdate, in their order, so that nothing follows something that has yet to move.</summary>
public enum LateRound
{
    First,
    Camera,
    Figures,
    Held,
    Screen,
    Panels,
}

[AttributeUsage(AttributeTargets.Class)]
public sealed class LateAttribute(LateRound round) : Attribute
{
    public LateRound Round { get; } = round;
}

/// <summary>Marks a plain record that belongs to its component: every copy of the component gets one of its own.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class InlineAttribute : Attribute;

/// <summary>Marks a public member that copies don't take over.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotCopiedAttribute : Attribute;
