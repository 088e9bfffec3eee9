namespace GameLib;

public enum EStarKind
{
    None,
    Normal,
    Master,
}
