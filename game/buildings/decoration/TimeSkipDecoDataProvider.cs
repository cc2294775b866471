using Tuppets.Core;

namespace Tuppets.Buildings;

/// <summary>A decoration that lets other work end sooner.</summary>
public class TimeSkipDecoDataProvider(GameEntity owner, VODecorationTemplate template, VODecoration data, IMessageBus messageBus)
    : DecorationDataProvider(owner, template, data, messageBus);
