namespace Tuppets.Content.Builder;

/// <summary>Adds texts that follow from the rest of the content, such as a list of all sounds. A new class is enough: it is found by its type.</summary>
public interface IContentText
{
    void Add(ContentTree tree);
}
