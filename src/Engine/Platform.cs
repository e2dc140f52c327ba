namespace Velmoria.Engine;

/// <summary>A colour with components from 0 to 1, as vertices and materials carry it.</summary>
public struct Color4(float r, float g, float b, float a)
{
    public float R = r, G = g, B = b, A = a;
}
