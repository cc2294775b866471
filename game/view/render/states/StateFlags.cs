namespace Tuppets.View;

/// <summary>The states that must hold, and those that must not, for a part to be seen.</summary>
internal sealed class StateFlags(string[] required, string[] forbidden, string prefix = "")
{
    private readonly string[] _required = Array.ConvertAll(required, flag => prefix + flag);
    private readonly string[] _forbidden = Array.ConvertAll(forbidden, flag => prefix + flag);

    public bool AreGiven(IVisualGameEntityBinding binding)
    {
        foreach (var flag in _required)
        {
            if (!binding.HasStateFlag(flag))
                return false;
        }
        foreach (var flag in _forbidden)
        {
            if (binding.HasStateFlag(flag))
                return false;
        }
        return true;
    }
}
