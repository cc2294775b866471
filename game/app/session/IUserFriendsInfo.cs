/*
 * Narrows the player's record to its writable limit of friend slots.
 */
namespace Tuppets.App;

public interface IUserFriendsInfo
{
    int MaxFriendSlots { get; set; }
}
