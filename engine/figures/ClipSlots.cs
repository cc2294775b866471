namespace Engine;

/// <summary>Clips by the name of the slot in which they play. A state that plays already goes on with the clip it has.</summary>
public sealed class ClipSlots
{
    private readonly Dictionary<string, Clip> _clips = [];

    internal ClipSlots()
    {
    }

    /// <summary>Null: what the machine or the model has under that name.</summary>
    public Clip? this[string slot]
    {
        get => _clips.GetValueOrDefault(slot);
        set
        {
            if (value is null)
                _clips.Remove(slot);
            else
                _clips[slot] = value;
        }
    }
}
