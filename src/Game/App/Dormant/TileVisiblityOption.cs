namespace GameLib.App;

/// <summary>The layers that the level tools show.</summary>
public enum TileVisiblityOption
{
    All,
    FloorAndFigure,
    FigureOnly,
}
