namespace Tuppets.App;

public interface IUserService
{
    /// <summary>Asks with the next batch for what the server has to tell.</summary>
    void GetNotifications();
}
