/*
 * Numbers the roles by position, from 0 for User to 9 for Banned_By_Payment, so inserting one
 * shifts those after it.
 */
namespace Tuppets.App;

public enum UserRole
{
    User,
    Tester,
    Admin,
    Deleted,
    Editor,
    Banned_Role,
    Banned_By_Multi,
    Banned_By_Cheat,
    Banned_By_Insult,
    Banned_By_Payment,
}
