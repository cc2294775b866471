using Tuppets.Ui;

namespace Tuppets.Items;

/// <summary>Takes what is dragged out of the warehouse.</summary>
public abstract class DropProductHandler : DropHandler<IUserProduct>;
