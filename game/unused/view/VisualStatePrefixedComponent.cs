namespace Tuppets.View;

/// <summary>Follows states whose names begin alike, such as those of one branch of upgrades.</summary>
public class VisualStatePrefixedComponent : VisualStateComponent
{
    public string Prefix = "";

    private protected override StateFlags Flags => new(RequiredStateFlags, ForbiddenStateFlags, Prefix);
}
