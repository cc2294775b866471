using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>From now on the loading screen waits for the player's start before it hides.</summary>
public class ShowIntroMessage(object sender) : MessageBase(sender);

/// <summary>The loading screen has just been hidden.</summary>
public class LoadingScreenHiddenMessage(object sender) : MessageBase(sender);

/// <summary>The player has pressed the start button.</summary>
public class OnHideLoadingScreenMessage(object sender) : MessageBase(sender);
