using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>Room for so many pieces.</summary>
public interface IStorage
{
    int Space { get; }
}

public class VOStorage(int space) : IStorage
{
    public int Space { get; set; } = space;
}

/// <summary>The warehouse has more room now, or less.</summary>
public class StorageSpaceChangedMessage(object sender, IStorage old, IStorage @new) : MessageBase(sender)
{
    public IStorage Old { get; } = old;

    public IStorage New { get; } = @new;
}
