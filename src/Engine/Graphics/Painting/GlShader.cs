using Raylib_cs;

namespace Yorunami.Engine;

internal sealed class GlShader : IDisposable
{
    // OpenGL divides the position by its last number, the depth. So the shader first multiplies the position by the depth. The
    // corners then stay where they are, and only the texture between them is drawn in perspective.
    private const string VertexSource = """
        #version 330
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 vertexUv;
        layout(location = 2) in vec4 vertexTint;
        layout(location = 3) in float depth;
        uniform vec4 view; // Screen units to clip space.
        out vec2 uv;
        out vec4 tint;
        void main() {
            uv = vertexUv;
            tint = vertexTint;
            gl_Position = vec4((position * view.xy - 1.0) * depth, 0.0, depth);
        }
        """;

    // What "values" means is up to the shader. "region" is the corner and the size of the part of the texture that is drawn.
    // The red, green and blue of all colours are already multiplied by the alpha. So vec3(texel.a) is white.
    private const string FragmentHead = """
        #version 330
        in vec2 uv;
        in vec4 tint;
        uniform sampler2D picture;
        uniform vec4 values, region;
        out vec4 result;

        """;

    private const string Plain = "void main() { result = texture(picture, uv) * tint; }";

    // Without a display card, reading a texture takes most of the time of a pixel.
    private const string Untextured = "void main() { result = tint; }";

    // Fills the outline of the picture with the colour in "values".
    private const string Silhouette = "void main() { result = texture(picture, uv).a * values * tint; }";

    // The first of the "values" says how white the picture becomes, and the second how grey.
    private const string Figure = """
        void main() {
            vec4 texel = texture(picture, uv);
            vec3 rgb = mix(texel.rgb, vec3(dot(texel.rgb, vec3(0.299, 0.587, 0.114))), values.y);
            result = vec4(mix(rgb, vec3(texel.a), values.x), texel.a) * tint;
        }
        """;

    // Draws a band of light across the picture. The "values" are the band's direction (x and y), place and width. The light is
    // strongest in the middle of the band, where "band" is 1, and ends at the edges, where "band" is 0. The direction's y points
    // up, but the texture's y points down.
    private const string Shine = """
        const float strongest = 0.8;
        void main() {
            vec2 at = (uv - region.xy) / region.zw;
            float fromMiddle = abs(dot(values.xy, vec2(at.x, 1.0 - at.y)) - values.z);
            float band = 1.0 - fromMiddle * 2.0 / max(values.w, 0.001);
            vec4 texel = texture(picture, uv) * tint;
            result = vec4(mix(texel.rgb, vec3(texel.a), strongest * clamp(band, 0.0, 1.0)), texel.a);
        }
        """;

    // Fades what was drawn last, by covering it with an older copy of the window. Each pixel has the same place in the copy as in
    // the window.
    private const string DrawCopy =
        "void main() { result = vec4(texelFetch(picture, ivec2(gl_FragCoord.xy), 0).rgb, 1.0) * tint; }";

    private readonly Shader shader;
    private readonly int view, values, region;

    public GlShader(ShaderKind kind)
    {
        var body = kind switch
        {
            ShaderKind.Untextured => Untextured,
            ShaderKind.Figure => Figure,
            ShaderKind.Shine => Shine,
            ShaderKind.Silhouette => Silhouette,
            ShaderKind.DrawCopy => DrawCopy,
            _ => Plain,
        };
        shader = Raylib.LoadShaderFromMemory(VertexSource, FragmentHead + body);
        view = Raylib.GetShaderLocation(shader, "view");
        values = Raylib.GetShaderLocation(shader, "values");
        region = Raylib.GetShaderLocation(shader, "region");
    }

    public void Use(Vector4 viewValues, in Shading shading)
    {
        Rlgl.EnableShader(shader.Id);
        Set(view, viewValues);
        Set(values, shading.Values);
        Set(region, shading.Region);
    }

    public void Dispose() => Raylib.UnloadShader(shader);

    private static unsafe void Set(int location, Vector4 value)
    {
        // A value that the shader doesn't use has the location -1.
        if (location >= 0) Rlgl.SetUniform(location, &value, (int)ShaderUniformDataType.Vec4, 1);
    }
}
