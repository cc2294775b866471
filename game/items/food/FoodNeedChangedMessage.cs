using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>The tribe has begun or ceased to lack food.</summary>
public class FoodNeedChangedMessage(object sender, bool old, bool @new) : MessageBase(sender)
{
    public bool Old { get; } = old;

    public bool New { get; } = @new;
}
