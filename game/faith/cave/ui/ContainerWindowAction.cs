/*
 * Carries what a cave window works on: the container, and for a chamber window the record of its
 * chamber too.
 */
using Tuppets.Ui;

namespace Tuppets.Faith;

public class ContainerWindowAction(ContainerModule container) : BaseWindowAction
{
    public ContainerModule Container { get; } = container;
}

public class ChamberWindowAction(ContainerModule container, IContainerChamber chamber) : BaseWindowAction
{
    public ContainerModule Container { get; } = container;

    public IContainerChamber Chamber { get; } = chamber;
}
