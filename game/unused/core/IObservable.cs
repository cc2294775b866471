/*
 * Reads, sets and follows a value without knowing its type.
 */
namespace Tuppets.Core;

public interface IObservable
{
    object? GetValue();

    void SetValue(object? value);

    event Action? ValueChanged;
}
