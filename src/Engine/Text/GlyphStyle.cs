/*
 * Three looks for a glyph, held in one byte; Plain is the default.
 */
namespace GameLib.Engine;

internal enum GlyphStyle : byte
{
    Plain, Outlined, Shadow,
}
