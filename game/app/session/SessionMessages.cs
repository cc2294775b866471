using Tuppets.Core;

namespace Tuppets.App;

/// <summary>The server has said whether it still speaks with this version of the game.</summary>
public class GameVersionValidatedMessage(object sender, bool versionValid) : MessageBase(sender)
{
    public bool VersionValid { get; } = versionValid;
}

/// <summary>The player is logged in; now the services start.</summary>
public class UserLoggedInMessage(object sender) : MessageBase(sender);

/// <summary>The player's record is there. Every feature takes its own part of it.</summary>
public class UserDataReceivedMessage(object sender, GetUserResponse userData) : MessageBase(sender)
{
    public GetUserResponse UserData { get; } = userData;
}

/// <summary>The answer to a wish for another name.</summary>
public class UserNameChangedMessage(object sender, ChangeUserNameResponse response) : MessageBase(sender)
{
    public ChangeUserNameResponse Response { get; } = response;
}

/// <summary>What the server says to a login name.</summary>
public class ValidatedCredentialsMessage(object sender, ValidatedCredentialsMessage.Reason messageReason) : MessageBase(sender)
{
    public enum Reason
    {
        UsernameAllreadyGiven,
        PasswordsDontMatch,
        CredentialsAreValid,
        AccountSet,

        /// <summary>The server refused for another reason; the player may try again.</summary>
        Refused,
    }

    public Reason MessageReason { get; } = messageReason;
}
