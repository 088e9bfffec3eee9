namespace GameLib.Avatar;

/// <summary>Lets the avatar stand calmly, for portraits.</summary>
public sealed class BasicController() : MainController("ac_BasicAvatar");
