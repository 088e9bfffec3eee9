namespace GameLib;

public enum EPuzzlePlayCategory
{
    Single = 16,
    Multi = 32,
    MASK = 240,
}
