namespace GameLib.Engine;

/// <summary>A line: its letters, its width without the spaces at its end, and where it lies below the top of the text.</summary>
internal readonly record struct TextLine(int First, int End, int TextIndex, float Width, float Top, float Baseline, float Height);
