/*
 * Carries nothing but its sender: that it arrives is the news.
 */
using Tuppets.Core;

namespace Tuppets.Tutorial;

public class TutorialFinishedMessage(object sender) : MessageBase(sender);
