using Tuppets.Core;

namespace Tuppets.View;

// How the tutorial narrows what the player may touch. An identifier is a template id, "employees", "employees_female",
// "employees_male", or the name of a kind of entity.

public sealed class SetAllowedInputMessage(object sender, AllowedInput allowed) : MessageBase(sender)
{
    public AllowedInput Allowed { get; } = allowed;
}

/// <summary>From the first one on, only what was named may be touched.</summary>
public sealed class SetInteractableEntitiesMessage(object sender, string identifier) : MessageBase(sender)
{
    public string Identifier { get; } = identifier;
}

/// <summary>The objects of that template may not be touched.</summary>
public sealed class UnSetInteractableEntitiesMessage(object sender, string identifier) : MessageBase(sender)
{
    public string Identifier { get; } = identifier;
}

/// <summary>Everything may be touched again.</summary>
public sealed class ClearInteractableEntitiesMessage(object sender) : MessageBase(sender);
