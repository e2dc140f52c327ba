/*
 * Decodes a PNG stream into pixels multiplied with alpha. Read checks the fixed-size header, then
 * pulls unpacked rows through a ZLibStream fed by Data, which joins the payloads of the data
 * chunks. Each row passes through Restore, which undoes its filter with the help of the row above,
 * and then Multiply, which writes it into the picture. The row buffers keep the plain colours,
 * because the filter of the next row refers to those. The file must be able to seek, as Data jumps
 * over what it doesn't need.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Velmoria.Engine;

/// <summary>
/// Reads the pictures that the content builder writes: four channels of 8 bit, rows in order. The graphics library
/// could, too, but reads all fonts of the machine before the first one.
/// </summary>
internal static class PngFile
{
    const int Signature = 8, ColourAndAlpha = 6;

    /// <summary>Null when it is another kind of PNG; throws when it is damaged.</summary>
    public static Pixels? Read(Stream file)
    {
        // Signature, length and type of the first chunk, its 13 bytes and its checksum: 33 bytes.
        // The file then stands at the head of the next chunk, where Data begins.
        Span<byte> head = stackalloc byte[Signature + 8 + 13 + 4];
        file.ReadExactly(head);
        var form = head[(Signature + 8)..];
        int width = BinaryPrimitives.ReadInt32BigEndian(form), height = BinaryPrimitives.ReadInt32BigEndian(form[4..]);
        // Depth, kind of colours, and three methods of which only the first is known here.
        if (!(form[8] == 8 && form[9] == ColourAndAlpha && form[10] == 0 && form[11] == 0 && form[12] == 0)) return null;
        // Belongs to this method until it is returned; the catch below disposes of it when a row
        // fails.
        var pixels = new Pixels(width, height);
        try
        {
            using var rows = new ZLibStream(new Data(file), CompressionMode.Decompress);
            // A pixel of nothing stands before the first one of each row.
            uint[] above = new uint[width + 1], row = new uint[width + 1];
            for (var y = 0; y < height; y++)
            {
                var filter = rows.ReadByte();
                // Throws when the data ends early, so no half-filled picture is returned. Slot 0
                // is left out and stays zero.
                rows.ReadExactly(MemoryMarshal.AsBytes(row.AsSpan(1)));
                Restore(filter, row, above);
                Multiply(row.AsSpan(1), pixels.Row(y));
                (above, row) = (row, above);
            }
            return pixels;
        }
        catch
        {
            pixels.Dispose();
            throw;
        }
    }

    /// <summary>Each byte was stored as its difference from what its neighbours foretell.</summary>
    static void Restore(int filter, uint[] row, uint[] above)
    {
        // Four channels are worked on at once, in 16 bits each, since sums reach 510 and
        // differences fall below zero. Neighbours outside the picture count as zero.
        var left = Vector128<short>.Zero;
        var corner = Vector128<short>.Zero;
        var low = Vector128.Create((short)0xff);
        // Filter 0 means the bytes were stored as they are, so the row stays untouched.
        for (var i = 1; i < row.Length && filter != 0; i++)
        {
            var up = Wide(above[i]);
            var foretold = filter switch
            {
                1 => left,
                2 => up,
                3 => left + up >>> 1,
                4 => Nearest(left, up, corner),
                _ => throw new InvalidDataException(),
            };
            // The sum wraps at 256: 200 stored and 100 foretold make 300, kept as 44. The result
            // is also the left neighbour of the next pixel.
            left = Wide(row[i]) + foretold & low;
            // Must come after the forecast: this pixel's upper neighbour is the next one's upper
            // left.
            corner = up;
            row[i] = Vector128.Narrow(left.AsUInt16(), left.AsUInt16()).AsUInt32().ToScalar();
        }

        static Vector128<short> Wide(uint pixel) => Vector128.WidenLower(Vector128.CreateScalar(pixel).AsByte()).AsInt16();

        static Vector128<short> Nearest(Vector128<short> left, Vector128<short> up, Vector128<short> corner)
        {
            // The estimate is left + up - corner, so its distance to left is |up - corner|, to up
            // |left - corner|, and to corner the size of both differences added. Left 100, up 50,
            // corner 60 give 10, 40 and 30: left wins.
            Vector128<short> a = up - corner, b = left - corner;
            Vector128<short> toLeft = Vector128.Abs(a), toUp = Vector128.Abs(b), toCorner = Vector128.Abs(a + b);
            var closest = Vector128.Min(Vector128.Min(toLeft, toUp), toCorner);
            // On a tie left goes before up, and up before corner; the format demands this order,
            // and another would spoil the rest of the picture.
            return Vector128.ConditionalSelect(Vector128.Equals(toLeft, closest), left,
                Vector128.ConditionalSelect(Vector128.Equals(toUp, closest), up, corner));
        }
    }

    /// <summary>Multiplies the colours with alpha, rounded.</summary>
    static void Multiply(ReadOnlySpan<uint> row, Span<uint> into)
    {
        for (var x = 0; x < into.Length; x++)
        {
            uint pixel = row[x], alpha = pixel >> 24;
            // Opaque pixels need no arithmetic, and clear ones become zero in all channels,
            // whatever colour they held.
            into[x] = alpha == 255 ? pixel : alpha == 0 ? 0
                : Part(pixel & 255, alpha) | Part(pixel >> 8 & 255, alpha) << 8 | Part(pixel >> 16 & 255, alpha) << 16 | alpha << 24;
        }

        // Divides by 255 with rounding, without a division: colour 200 at alpha 128 gives 25728 *
        // 257 >> 16 = 100, for 100.39.
        static uint Part(uint colour, uint alpha) => (colour * alpha + 128) * 257 >> 16;
    }

    /// <summary>What the data chunks of the file hold together.</summary>
    sealed class Data(Stream file) : Stream
    {
        /// <summary>
        /// Bytes of the current data chunk not yet handed out.
        /// </summary>
        int left;
        /// <summary>
        /// True when the last head read was that of a data chunk, whose checksum then still lies
        /// ahead.
        /// </summary>
        bool begun;

        public override int Read(Span<byte> buffer)
        {
            Span<byte> head = stackalloc byte[8];
            // A loop, because other chunks may stand in between and a data chunk may be empty.
            while (left == 0)
            {
                // Steps over the checksum, which is not compared.
                if (begun) file.Seek(4, SeekOrigin.Current);
                file.ReadExactly(head);
                var length = BinaryPrimitives.ReadInt32BigEndian(head);
                // Lengths of 2^31 and more turn negative here and are refused.
                if (length < 0) throw new InvalidDataException();
                begun = head[4..].SequenceEqual("IDAT"u8);
                if (begun) left = length;
                else if (head[4..].SequenceEqual("IEND"u8)) return 0;
                else file.Seek(length + 4L, SeekOrigin.Current);
            }
            // Stays within the chunk, and the file may deliver less than asked, so only what came
            // is taken off.
            var count = file.Read(buffer[..Math.Min(buffer.Length, left)]);
            left -= count;
            return count;
        }

        public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));
        public override bool CanRead => true;
        public override bool CanSeek => false;
        public override bool CanWrite => false;
        public override long Length => throw new NotSupportedException();
        public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }
        public override void Flush() { }
        public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
        public override void SetLength(long value) => throw new NotSupportedException();
        public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
    }
}
