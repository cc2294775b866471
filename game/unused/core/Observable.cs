namespace Tuppets.Core;

/// <summary>A value that tells each time it is set, also to what it was.</summary>
public class Observable<T>(T value) : IObservable
{
    private T _value = value;
    private bool _isAnnouncing;

    public event Action? ValueChanged;

    /// <summary>Handlers of the change can't set it again.</summary>
    public T Value
    {
        get => _value;
        set
        {
            if (_isAnnouncing)
                return;
            _isAnnouncing = true;
            try
            {
                _value = value;
                ValueChanged?.Invoke();
            }
            finally
            {
                _isAnnouncing = false;
            }
        }
    }

    public static implicit operator T(Observable<T> observable) => observable.Value;

    public object? GetValue() => Value;

    public void SetValue(object? value) => Value = (T)value!;
}
