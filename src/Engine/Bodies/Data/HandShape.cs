/*
 * Names the hand poses that a SwitchKey stores as its value.
 */
namespace GameLib.Engine;

public enum HandShape : byte { Relaxed, Open, Fist, Point, Peace, Heart }
