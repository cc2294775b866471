namespace Tuppets.App;

public class ChangeUserNameResponse
{
    public const string CHANGE_NAME_STATE_USER_EXISTS = "user_exists";
    public const string CHANGE_NAME_STATE_SAME_NAME = "same_name";

    /// <summary>Why the name was refused.</summary>
    public string? State { get; set; }

    public bool Success { get; set; }

    /// <summary>The name that the player asked for.</summary>
    public string? Username { get; set; }
}
