using System.Runtime.CompilerServices;

namespace Tuppets.Core;

/// <summary>The usual base of messages. It never keeps its sender alive.</summary>
public abstract class MessageBase : IMessage
{
    // PERF: a weak reference is dear to make and to collect, so all messages of one sender share theirs.
    private static readonly ConditionalWeakTable<object, WeakReference<object>> _references = new();

    private readonly WeakReference<object> _sender;

    protected MessageBase(object sender)
    {
        ArgumentNullException.ThrowIfNull(sender);
        _sender = _references.GetValue(sender, static target => new WeakReference<object>(target));
    }

    public object? Sender => _sender.TryGetTarget(out var sender) ? sender : null;
}
