using Tuppets.Content.Builder;

namespace Tuppets.Content.Figures;

/// <summary>Tells the game where each clip is; it asks for a clip of a set as "set_clip".</summary>
public sealed class ClipList : IContentText
{
    public void Add(ContentTree tree) =>
        ResourceList.Add(tree, "animations.xml", "animations", from path in ResourceList.Below(tree, "Animations") where path.Count(c => c == '/') == 2 select (path["Animations/".Length..].Replace('/', '_'), path));
}
