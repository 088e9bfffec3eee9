namespace GameLib.App;

/// <summary>About a stage that is played against time.</summary>
public sealed class GameStartBattleInfo : GameStartInfoParent;
