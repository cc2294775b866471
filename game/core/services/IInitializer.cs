/*
 * Contract for registering initializable objects under an integer priority, starting them and
 * asking whether all are ready.
 */
namespace Tuppets.Core;

public interface IInitializer
{
    bool AllInitialized { get; }

    void InitializeAll();

    void RegisterInitializable(IInitializable initializable, int priority);
}
