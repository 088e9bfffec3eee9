namespace GameLib.App;

/// <summary>The panel about a stage that is played against time.</summary>
public sealed class GameStartBattleInfo : GameStartInfoParent;
