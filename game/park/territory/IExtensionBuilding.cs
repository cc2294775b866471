namespace Tuppets.Park;

/// <summary>The building that opens an extension.</summary>
public interface IExtensionBuilding
{
    IParkExtension? Extension { get; }

    /// <summary>The extension is bought.</summary>
    void PlayExtensionAnimation();
}
