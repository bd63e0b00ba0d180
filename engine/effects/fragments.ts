/** Fragment shaders of the effects. Colours are premultiplied with their alpha. */
const head = `
in vec2 vTextureCoord;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform highp vec4 uInputSize;
uniform highp vec4 uOutputFrame;
`;

const grayscaleSprite = `${head}
void main() {
  vec4 color = texture(uTexture, vTextureCoord);
  finalColor = vec4(vec3(0.25 * (color.r + color.g + color.b)), color.a);
}`;

const flicker = `${head}
uniform float sineTime;
uniform vec3 flickColor;
void main() {
  vec4 color = texture(uTexture, vTextureCoord);
  finalColor = vec4(min(color.rgb + color.rgb * flickColor * sineTime, vec3(color.a)), color.a);
}`;

/**
 * Blurs with up to three rings of samples, except where the condition `sharp` is true. The condition can use `v`, which
 * goes from 0 at the upper edge to 1 at the lower one.
 */
const blur = (sharp: string) => `${head}
uniform float u_blurOffset;
uniform float u_blurStrength;
uniform float u_extent;
void main() {
  vec4 color = texture(uTexture, vTextureCoord);
  float v = vTextureCoord.y * uInputSize.y / uOutputFrame.w;
  finalColor = color;
  if (${sharp}) return;
  vec2 unit = u_blurOffset * uOutputFrame.zw * uInputSize.zw;
  vec2 last = (uOutputFrame.zw - 0.5) * uInputSize.zw;
  float width = u_blurStrength * 4.0;
  vec4 sum = color;
  for (int ring = 1; ring < 4; ring++) {
    float near = 1.0 - float(ring) / width;
    if (near <= 0.0) break;
    float weight = near * near * (3.0 - 2.0 * near);
    for (int i = 0; i < 4; i++) {
      vec2 step = i == 0 ? vec2(0.0, 1.0) : i == 1 ? vec2(1.0, 0.0) : vec2(1.4142, i == 2 ? 1.4142 : -1.4142);
      vec2 way = step * unit * float(ring);
      sum += weight * texture(uTexture, clamp(vTextureCoord + way, vec2(0.0), last));
      sum += weight * texture(uTexture, clamp(vTextureCoord - way, vec2(0.0), last));
    }
  }
  finalColor = sum.a > 0.0 ? vec4(sum.rgb / sum.a * color.a, color.a) : color;
}`;

export const fragments = {
  /** Greyscale and a quarter darker: for locked and disabled things. */
  grayscaleSprite,
  /** Brightens by `flickColor` times `sineTime`. */
  flicker,
  /** Blurs the whole texture. */
  blur_fade: blur('false'),
  /** Blurs from the upper edge down to `u_extent`. */
  blur_curtain: blur('v > u_extent'),
  /** Blurs from the lower edge up to `u_extent`. */
  blur_curtain_reverse: blur('v < 1.0 - u_extent'),
};

export type EffectName = keyof typeof fragments;
