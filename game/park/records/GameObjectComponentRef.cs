namespace Tuppets.Park;

/// <summary>What an object shows and does in one of its states.</summary>
public class GameObjectComponentRef
{
    public string id = "";

    /// <summary>None: whenever no other entry fits.</summary>
    public string? state;

    public string visualstate = "";

    public string type = "";

    /// <summary>The game component that the picture is built from.</summary>
    public string compref = "";

    public string skin = "";

    public string resourcePack = "";

    /// <summary>The state that follows when the animation has ended.</summary>
    public string animationcompletestate = "";

    public string animation = "";

    public string effect = "";

    public string workeractivity = "";

    public bool interruptable = true;
}
