/*
 * A common base class for view models that adds no members of its own.
 */
namespace Tuppets.Core;

public abstract class ViewModel : IViewModel;
