namespace GameLib.Engine;

/// <summary>The drawn look of solid bodies, as text for the graphics driver.</summary>
internal static class ToonShaders
{
    /// <summary>
    /// What the rows of the parameters hold. View: the matrix to the device, in four rows; the eye and the size of the outline at a
    /// distance of one. Lights: where the key and two rims come from, and the colours of key, shadow and rims. Surface: the texture's and
    /// the detail's part of their pages; the outline's bounds, pull and kind; the first shade with the darkest occlusion; the second shade
    /// with the rims' strength; colour, with how much of the shadow's it takes on; tint.
    /// </summary>
    private const string Names = """
        #define TEXTURE_PART S(0)
        #define DETAIL_PART S(1)
        #define NUMBERS S(2)
        #define SHADE0 S(3)
        #define SHADE1 S(4)
        #define COLOUR S(5)
        #define TINT S(6)

        """;

    private const string VertexHead = """
        #version 110
        uniform vec4 vs_uniforms_vec4[ROWS];
        uniform vec4 posFixup;
        attribute vec4 vs_v0;
        attribute vec4 vs_v1;
        attribute vec4 vs_v2;
        attribute vec4 vs_v3;
        attribute vec4 vs_v4;
        attribute vec4 vs_v5;
        attribute vec4 vs_v6;
        varying vec4 uv;
        #define U vs_uniforms_vec4
        #define S(i) U[5 + i]
        NAMES
        vec4 bx, by, bz;
        vec3 place() { vec4 p = vec4(vs_v0.xyz, 1.0); return vec3(dot(p, bx), dot(p, by), dot(p, bz)); }
        vec3 turn(vec3 n) { return normalize(vec3(dot(n, bx.xyz), dot(n, by.xyz), dot(n, bz.xyz))); }
        vec4 toDevice(vec3 at)
        {
            vec4 p = vec4(at, 1.0);
            vec4 q = vec4(dot(p, U[0]), dot(p, U[1]), dot(p, U[2]), dot(p, U[3]));
            q.y *= posFixup.y;
            q.xy += posFixup.zw * q.w;
            q.z = q.z * 2.0 - q.w;
            return q;
        }
        void follow()
        {
        #if BONES == 2
            ivec2 i = ivec2(vs_v4.xy) * 3 + 12;
            vec2 w = vs_v5.xy;
            bx = U[i.x] * w.x + U[i.y] * w.y;
            by = U[i.x + 1] * w.x + U[i.y + 1] * w.y;
            bz = U[i.x + 2] * w.x + U[i.y + 2] * w.y;
        #elif BONES == 4
            ivec4 i = ivec4(vs_v4) * 3 + 12;
            vec4 w = vs_v5;
            bx = U[i.x] * w.x + U[i.y] * w.y + U[i.z] * w.z + U[i.w] * w.w;
            by = U[i.x + 1] * w.x + U[i.y + 1] * w.y + U[i.z + 1] * w.z + U[i.w + 1] * w.w;
            bz = U[i.x + 2] * w.x + U[i.y + 2] * w.y + U[i.z + 2] * w.z + U[i.w + 2] * w.w;
        #else
            bx = U[12];
            by = U[13];
            bz = U[14];
        #endif
            uv = vs_v3.xyxy * vec4(TEXTURE_PART.zw, DETAIL_PART.zw) + vec4(TEXTURE_PART.xy, DETAIL_PART.xy);
        }

        """;

    private const string LitVertexMain = """
        varying vec4 normal;
        varying vec4 view;
        varying vec2 hair;
        void main()
        {
            follow();
            vec3 at = place();
            vec3 n = turn(vs_v1.xyz);
            vec3 v = at - U[4].xyz;
            // Locks of hair are open shells, so their inner side is lit like the outer one.
            if (NUMBERS.w > 0.5 && dot(n, v) > 0.12 * length(v)) n = -n;
            gl_Position = toDevice(at);
            normal = vec4(n, mix(SHADE0.w, 1.0, vs_v6.x));
            view = vec4(v, mix(0.3, 1.0, vs_v6.x) * vs_v6.y);
            hair = vs_v6.zw * 2.0 - 1.0;
        }

        """;

    private const string PixelHead = """
        #version 110
        uniform sampler2D ps_s0;
        uniform sampler2D ps_s1;
        uniform vec4 ps_uniforms_vec4[ROWS];
        varying vec4 uv;
        #define S(i) ps_uniforms_vec4[i]
        #define L(i) ps_uniforms_vec4[7 + i]
        NAMES

        """;

    private const string LitPixelMain = """
        varying vec4 normal;
        varying vec4 view;
        varying vec2 hair;
        void main()
        {
            vec4 texel = texture2D(ps_s0, uv.xy) * vec4(COLOUR.rgb, 1.0);
        #ifdef DETAILED
            vec4 detail = texture2D(ps_s1, uv.zw);
            texel.rgb = texel.rgb * (1.0 - detail.a) + detail.rgb;
        #endif
            vec3 n = normalize(normal.xyz);
            vec3 v = normalize(view.xyz);
            float key = (dot(n, L(0).xyz) * 0.5 + 0.5) * normal.w;
            vec2 steps = clamp((vec2(key) - vec2(0.490, 0.260)) * 50.0, 0.0, 1.0);
            vec3 lit = mix(mix(SHADE1.rgb, SHADE0.rgb, steps.y) * mix(vec3(1.0), L(4).rgb, COLOUR.a), L(3).rgb, steps.x);
        #ifdef HAIR
            // The position of the highlight comes from the model: computed from the light, each lock would have its own.
            float band = clamp((0.30 * (1.0 - hair.x * hair.x) - abs(hair.y)) * 14.0, 0.0, 1.0);
            texel.rgb = mix(texel.rgb, vec3(1.0), 0.5 * band);
        #endif
            vec3 colour = texel.rgb * mix(lit, vec3(1.0), texel.a);
            vec2 side = clamp(vec2(dot(n, L(1).xyz), dot(n, L(2).xyz)) * 1.6, 0.0, 1.0) * 0.65 + 0.35;
            // On white cloth a coloured rim looks like a stain.
            float white = min(texel.r, min(texel.g, texel.b));
            vec2 rims = clamp(((1.0 + dot(n, v)) * side - vec2(0.67, 0.68)) * 20.0, 0.0, 1.0) * (view.w * SHADE1.w * (1.0 - 0.6 * white * white));
            // On warm cloth a cool one turns grey.
            rims.x *= 1.0 - 0.85 * clamp((texel.r - min(texel.g, texel.b)) * 3.0 - 0.6, 0.0, 1.0);
            colour = mix(colour, colour * 0.35 + L(5).rgb, rims.x);
            colour = mix(colour, colour * 0.40 + L(6).rgb, rims.y);
            gl_FragColor = vec4(colour * TINT.rgb, 1.0);
        }

        """;

    private const string HullVertexMain = """
        varying float lining;
        void main()
        {
            follow();
            vec3 at = place();
            float width = clamp(U[4].w * dot(vec4(at, 1.0), U[3]), NUMBERS.x, NUMBERS.y);
            at += turn(vs_v2.xyz) * (abs(vs_v2.w) * width);
            // Some devices read a packed nothing as 1/65535.
            lining = abs(vs_v2.w) < 0.00002 && NUMBERS.w == 0.0 ? 1.0 : 0.0;
            // Locks that hang together share one outline: between them it lies too deep to be seen.
            // So do linings, which would show through cloth that bends.
            // The wider it is on a small figure, the deeper it lies, or it would show in dashes where one lock hardly rises from the next.
            float depth = vs_v2.w < 0.0 || lining > 0.0 ? NUMBERS.x * 12.0 : max(NUMBERS.z, (width - NUMBERS.x) * 4.0);
            gl_Position = toDevice(at + normalize(at - U[4].xyz) * depth);
        }

        """;

    private const string HullPixelMain = """
        varying float lining;
        void main()
        {
            vec3 colour = texture2D(ps_s0, uv.xy).rgb * COLOUR.rgb;
            // A lining has no outline. Where cloth folds sharply it is seen from behind, as a part of that cloth.
            vec3 ink = mix(colour * SHADE1.rgb * 0.42 + vec3(0.03, 0.018, 0.072), colour * SHADE0.rgb, lining);
            gl_FragColor = vec4(ink * TINT.rgb, 1.0);
        }

        """;

    private const string FlatVertexMain = """
        varying vec4 painted;
        void main()
        {
            follow();
            vec3 at = place();
            vec3 eye = normalize(U[4].xyz - at);
            gl_Position = toDevice(at + eye * NUMBERS.z);
            painted = vs_v6;
            // Brows shine through the fringe before them, but not through that beside a face that is turned away.
            if (NUMBERS.w > 0.5 && NUMBERS.z > NUMBERS.x * 4.0) painted.a *= 0.62 * clamp((dot(turn(vs_v1.xyz), eye) - 0.6) * 4.0, 0.0, 1.0);
        }

        """;

    // Premultiplied colours. SHADE0.x is how much of the colours' own opacity counts, y an opacity of its own.
    private const string FlatPixelMain = """
        varying vec4 painted;
        void main()
        {
            vec4 colour = texture2D(ps_s0, uv.xy) * vec4(painted.rgb * painted.a, painted.a) * COLOUR * TINT;
            gl_FragColor = vec4(colour.rgb, colour.a * SHADE0.x + SHADE0.y);
        }

        """;

    /// <summary>How many rows each parameter has: View, Surface, Lights, and the bones.</summary>
    public const int ViewRows = 5, SurfaceRows = 7, LightRows = 7, BoneRows = 3 * ModelMesh.MaxBones;

    /// <param name="bones">How many move a vertex: 0 (all vertices follow the same one), 2 or 4.</param>
    public static string LitVertex(int bones) => Vertex(LitVertexMain, bones);

    /// <inheritdoc cref="LitVertex"/>
    public static string HullVertex(int bones) => Vertex(HullVertexMain, bones);

    /// <inheritdoc cref="LitVertex"/>
    public static string FlatVertex(int bones) => Vertex(FlatVertexMain, bones);

    public static string LitPixel(bool isHair, bool isDetailed) =>
        Pixel(LitPixelMain, SurfaceRows + LightRows, (isHair ? "#define HAIR\n" : "") + (isDetailed ? "#define DETAILED\n" : ""));

    public static string HullPixel => Pixel(HullPixelMain, SurfaceRows);

    public static string FlatPixel => Pixel(FlatPixelMain, SurfaceRows);

    private static string Vertex(string main, int bones) =>
        Fill(VertexHead + main, ViewRows + SurfaceRows + (bones > 0 ? BoneRows : 3), $"#define BONES {bones}\n");

    private static string Pixel(string main, int rows, string switches = "") => Fill(PixelHead + main, rows, switches);

    private static string Fill(string code, int rows, string switches) =>
        code.Replace("ROWS", rows.ToString()).Replace("NAMES", Names).Replace("#version 110", "#version 110\n" + switches);
}
