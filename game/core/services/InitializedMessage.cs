namespace Tuppets.Core;

/// <summary>One service has become ready.</summary>
public class InitializedMessage(object sender, IInitializable initializedObject) : MessageBase(sender)
{
    public IInitializable InitializedObject { get; } = initializedObject;
}
