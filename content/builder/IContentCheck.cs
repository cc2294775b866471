namespace Tuppets.Content.Builder;

/// <summary>Looks for one kind of fault in the finished trees. A new class is enough: it is found by its type.</summary>
public interface IContentCheck
{
    IEnumerable<Fault> Check(ContentTree tree);
}
