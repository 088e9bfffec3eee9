namespace GameLib;

/// <summary>Which layers the level tools show.</summary>
public enum TileVisiblityOption
{
    All,
    FloorAndFigure,
    FigureOnly,
}
