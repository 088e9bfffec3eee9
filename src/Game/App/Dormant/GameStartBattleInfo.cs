namespace GameLib;

/// <summary>About a stage that is played against time.</summary>
public sealed class GameStartBattleInfo : GameStartInfoParent;
