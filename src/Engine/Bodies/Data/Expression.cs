namespace GameLib.Engine;

/// <summary>The moods of a face, in the order of the cells on its sheet, row by row.</summary>
public enum Expression : byte { Smile, Joy, Blink, Laugh, Wink, Worry, Plead, Wow, Angry, Sad }
