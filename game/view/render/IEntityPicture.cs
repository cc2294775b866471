using Tuppets.Core;

namespace Tuppets.View;

/// <summary>A part of a scene template that is told whom it shows, each time the template is put in its place.</summary>
public interface IEntityPicture
{
    void Show(GameEntity entity);
}
