/*
 * Names the codes in the portal's error replies; the numbers are matched by value, so they mustn't
 * shift.
 */
namespace Tuppets.App;

public enum PortalErrorCode
{
    RegisterBadConsumerKey = 10,
    RegisterInvalidName = 12,
    RegisterInvalidEmail = 13,
    RegisterInvalidPassword = 14,
    FailedUnknown = 15,
    LoginInvalidCredentials = 102,
    LoginBlockedAccount = 245,
}
