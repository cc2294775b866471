/*
 * Numbers shared by the login and account methods: success is positive, plain failure is zero, and
 * each specific reason has a negative value of its own.
 */
namespace Tuppets.Server.User;

/// <summary>What logins and account calls answer.</summary>
public static class LoginCode
{
    public const int Success = 1;
    public const int Failure = 0;
    public const int IdentityNotFound = -1;
    public const int NameTaken = -2;
    public const int CredentialInvalid = -3;
    public const int Uncategorized = -4;
    public const int LinkPortal = -5;
    public const int AccountDeleted = -6;
    public const int AccountBanned = -7;
}
