/*
 * Where StartOf places a line within the box; Left is the default.
 */
namespace GameLib.Engine;

public enum TextAlign
{
    Left, Center, Right,
}
