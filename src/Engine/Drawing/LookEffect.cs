/*
 * Holds the GLSL for flat quads and packs it, through EffectFile, into one effect with two
 * techniques that share a vertex shader. Renderer sets the parameters by name but picks the
 * technique by index: 0 for a plain look without a mask, 1 for the rest. Colours are premultiplied
 * throughout, so tint and mask scale all four channels.
 */
using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

/// <summary>The shaders of everything flat.</summary>
internal static class LookEffect
{
    /// <summary>
    /// Each uniform row is one column of the camera's matrix, so a dot product gives one
    /// coordinate; depth stays 0 because flat things are ordered by drawing.
    /// </summary>
    private const string VertexShader = """
        #version 110
        uniform vec4 vs_uniforms_vec4[3];
        uniform vec4 posFixup;
        attribute vec4 vs_v0;
        attribute vec4 vs_v1;
        attribute vec4 vs_v2;
        varying vec4 colour;
        varying vec2 uv;
        void main()
        {
            gl_Position = vec4(dot(vs_v0, vs_uniforms_vec4[0]), dot(vs_v0, vs_uniforms_vec4[1]), 0.0, dot(vs_v0, vs_uniforms_vec4[2]));
            gl_Position.y = gl_Position.y * posFixup.y;
            gl_Position.xy += posFixup.zw * gl_Position.ww;
            colour = vs_v1;
            uv = vs_v2.xy;
        }

        """;

    private const string PlainShader = """
        #version 110
        uniform sampler2D ps_s0;
        varying vec4 colour;
        varying vec2 uv;
        void main() { gl_FragColor = texture2D(ps_s0, uv) * colour; }

        """;

    // x: grey, y: strength, z: flash; then the flash colour; then two rows from pixels of the target to the mask's page,
    // and the part of that page within which the mask lies.
    private const string SpecialShader = """
        #version 110
        uniform sampler2D ps_s0;
        uniform sampler2D ps_s1;
        uniform vec4 ps_uniforms_vec4[5];
        varying vec4 colour;
        varying vec2 uv;
        void main()
        {
            vec4 look = ps_uniforms_vec4[0];
            vec4 texel = texture2D(ps_s0, uv);
            float light = dot(texel.rgb, vec3(0.299, 0.587, 0.114));
            texel.rgb = mix(texel.rgb, vec3(light), look.x);
            texel.rgb = mix(texel.rgb, ps_uniforms_vec4[1].rgb * texel.a, look.z);
            texel.rgb += (texel.rgb + texel.a * 0.25) * look.y;
            vec4 result = texel * colour;
            if (look.w > 0.0)
            {
                vec3 pixel = vec3(gl_FragCoord.xy, 1.0);
                vec2 at = vec2(dot(pixel, ps_uniforms_vec4[2].xyz), dot(pixel, ps_uniforms_vec4[3].xyz));
                vec4 inside = ps_uniforms_vec4[4];
                result *= texture2D(ps_s1, clamp(at, inside.xy, inside.zw)).a;
            }
            gl_FragColor = result;
        }

        """;

    public static Effect Create(GraphicsDevice device)
    {
        // Values come before shaders, since adding a shader looks their names up at once and an
        // unknown one would become index -1.
        var file = new EffectFile()
            .AddValues("ToDeviceX").AddValues("ToDeviceY").AddValues("ToDeviceW")
            .AddValues("Look").AddValues("FlashColour").AddValues("MaskU").AddValues("MaskV").AddValues("MaskPart");
        // Order counts: the inputs become vs_v0 to vs_v2, and the names fill rows 0 to 2.
        var corner = file.AddVertexShader(
            VertexShader, [new(VertexElementUsage.Position), new(VertexElementUsage.Color), new(VertexElementUsage.TextureCoordinate)], "ToDeviceX", "ToDeviceY", "ToDeviceW");
        file.AddTechnique("Plain", corner, file.AddPixelShader(PlainShader, 1));
        // The five names fill rows 0 to 4 as the shader reads them, so MaskPart is row 4, at byte
        // 64.
        file.AddTechnique("Special", corner, file.AddPixelShader(SpecialShader, 2, "Look", "FlashColour", "MaskU", "MaskV", "MaskPart"));
        return file.Create(device);
    }
}
