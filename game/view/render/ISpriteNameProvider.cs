using Tuppets.Park;

namespace Tuppets.View;

/// <summary>A module of an object that looks different by what it holds, such as a field with its crop.</summary>
public interface ISpriteNameProvider
{
    bool ProvidesSkinNameForComponent(GameObjectComponentRef component);

    string GetSkinNameForComponent(GameObjectComponentRef component);
}
