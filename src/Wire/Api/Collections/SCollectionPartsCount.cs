namespace GameLib.Wire;

/// <summary>Parts counted by where they are worn.</summary>
public record struct SCollectionPartsCount(
    int F, int H, int J, int P, int S, int R, int U, int G, int N, int C, int W, int T, int I, int A);
