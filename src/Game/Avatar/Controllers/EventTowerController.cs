namespace GameLib.Avatar;

/// <summary>Lets the avatar stand calmly and show its motions, in windows with a whole avatar.</summary>
public sealed class EventTowerController() : MainController("ac_EventTowerAvatar");
