/*
 * Names a rectangle's four sides, clockwise from Left, which is 0.
 */
namespace GameLib.Engine;

public enum Edge { Left, Top, Right, Bottom }
