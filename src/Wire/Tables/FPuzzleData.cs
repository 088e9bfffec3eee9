namespace GameLib.Wire;

/// <summary>One level's text under its name.</summary>
public struct FPuzzleData
{
    public string stageName;
    public string stageData;
}
