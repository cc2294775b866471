namespace Tuppets.Core;

/// <summary>Marks the view components that data can be bound to.</summary>
public interface IViewModel;
