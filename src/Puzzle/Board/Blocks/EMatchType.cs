namespace GameLib.Puzzle;

/// <summary>The six block colours. <see cref="MASK"/> covers the colour bits of a product id.</summary>
public enum EMatchType
{
    None,
    Type_1,
    Type_2,
    Type_3,
    Type_4,
    Type_5,
    Type_6,
    MASK = 0xF000,
}
