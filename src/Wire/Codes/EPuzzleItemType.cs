namespace GameLib.Wire;

/// <summary>The tools that a player can use on the board.</summary>
public enum EPuzzleItemType
{
    ToyHammer,
    YoYo,
    Glove,
}
