using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>An action button that stands for something, and hands that to whoever waits for the tap.</summary>
public abstract class DataButton<T> : ActionButton
{
    public event Action<T>? OnClick;

    [NotCopied]
    public T Data { get; private set; } = default!;

    public virtual void SetData(T data, IMessageBus messageBus)
    {
        Bus = messageBus;
        Data = data;
    }

    public virtual T GetData() => Data;

    public override void Click() => OnClick?.Invoke(Data);
}
