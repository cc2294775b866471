namespace Tuppets.App;

/// <summary>A feature of the publisher, such as the news: known by the interface that it serves.</summary>
public interface IModule
{
    void OnRegister();

    void OnGameInitialized();

    void Dispose();
}
