float hash(vec2 place) { return fract(sin(dot(place, vec2(12.9898, 78.233))) * 43758.5453); }

// From -0.5 to 0.5, evenly spread over neighbouring pixels.
float dither(vec2 pixel) { return fract(52.98 * fract(dot(pixel, vec2(0.0671, 0.00584)))) - 0.5; }
