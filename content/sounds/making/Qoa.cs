/*
 * Turns 16-bit samples into QOA bytes and back. Both directions run the same Predictor, and only
 * the difference between its guess and the sample is stored, as one of eight steps times a scale
 * factor. The encoder updates its predictor with the decoded value, not the true one, so that both
 * sides stay in step. Each frame begins with the state of the predictors, from which Decode
 * resumes; after it the slices of the channels alternate, each one big-endian word of 8 bytes.
 */
using System.Buffers.Binary;
using System.IO;

namespace Tuppets.Content.Sounds;

/// <summary>The "Quite OK Audio" format: 3.2 bits a sample, frames of 256 slices, slices of 20 samples.</summary>
public static class Qoa
{
    public const int SliceLength = 20;
    private const int FrameLength = 256 * SliceLength;

    private static readonly int[] ScaleFactors = [1, 7, 21, 45, 84, 138, 211, 304, 421, 562, 731, 928, 1157, 1419, 1715, 2048];
    /// <summary>
    /// The index into this array is what gets stored, and StepFor finds it for a rounded step from
    /// -8 to 8, offset by 8. A step of 3 reads StepFor[11] = 2, which stands for 2.5; a step of 0
    /// becomes 0.75, as there is no zero here.
    /// </summary>
    private static readonly double[] Steps = [0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7];
    private static readonly int[] StepFor = [7, 7, 7, 5, 5, 3, 3, 1, 0, 0, 2, 2, 4, 4, 6, 6, 6];
    /// <summary>
    /// Must stay below ScaleFactors and Steps: static fields are initialised in the order of the
    /// text, and the table is built from both.
    /// </summary>
    private static readonly int[,] Dequantised = MakeDequantised();

    /// <summary>
    /// Halves round away from zero to keep both signs symmetrical: with factor 1, 2.5 becomes 3 and
    /// -2.5 becomes -3.
    /// </summary>
    private static int[,] MakeDequantised()
    {
        var table = new int[16, 8];
        for (var s = 0; s < 16; s++)
            for (var q = 0; q < 8; q++)
                table[s, q] = (int)Math.Round(ScaleFactors[s] * Steps[q], MidpointRounding.AwayFromZero);
        return table;
    }

    /// <summary>Predicts each sample from the last four.</summary>
    private struct Predictor
    {
        public int H0, H1, H2, H3, W0, W1, W2, W3;

        /// <summary>
        /// Weights carry 13 fractional bits, so these are -1 and 2, and the guess continues a
        /// straight line: after 100 and 110 comes 220 - 100 = 120.
        /// </summary>
        public static Predictor Fresh => new() { W2 = -(1 << 13), W3 = 1 << 14 };

        public readonly int Next => (H0 * W0 + H1 * W1 + H2 * W2 + H3 * W3) >> 13;

        /// <summary>
        /// Moves each weight by about a sixteenth of the residual, towards what would have made the
        /// guess better. That needs the history behind the guess, so the shift comes last.
        /// </summary>
        public void Update(int sample, int residual)
        {
            var delta = residual >> 4;
            W0 += H0 < 0 ? -delta : delta;
            W1 += H1 < 0 ? -delta : delta;
            W2 += H2 < 0 ? -delta : delta;
            W3 += H3 < 0 ? -delta : delta;
            (H0, H1, H2, H3) = (H1, H2, H3, sample);
        }

        public readonly ulong History => Pack(H0, H1, H2, H3);
        public readonly ulong Weights => Pack(W0, W1, W2, W3);

        /// <summary>
        /// Keeps the low 16 bits of each value; the casts to short in Unpack bring the sign back.
        /// </summary>
        private static ulong Pack(int a, int b, int c, int d) =>
            (ulong)(ushort)a << 48 | (ulong)(ushort)b << 32 | (ulong)(ushort)c << 16 | (ushort)d;

        public static Predictor Unpack(ulong history, ulong weights) => new()
        {
            H0 = (short)(history >> 48),
            H1 = (short)(history >> 32),
            H2 = (short)(history >> 16),
            H3 = (short)history,
            W0 = (short)(weights >> 48),
            W1 = (short)(weights >> 32),
            W2 = (short)(weights >> 16),
            W3 = (short)weights,
        };
    }

    /// <summary>Encodes samples[channel][time]. A loop starts with the predictor as its end leaves it, so the seam is as clean as the rest.</summary>
    public static byte[] Encode(short[][] samples, int rate, bool loop)
    {
        var start = Enumerable.Repeat(Predictor.Fresh, samples.Length).ToArray();
        // Run only for its effect on start: EncodeFrom leaves the final predictors in the array,
        // and these bytes are dropped.
        if (loop)
            EncodeFrom(samples, rate, start);
        return EncodeFrom(samples, rate, start);
    }

    private static byte[] EncodeFrom(short[][] samples, int rate, Predictor[] predictors)
    {
        int channels = samples.Length, length = samples[0].Length;
        var file = new MemoryStream();
        void Write(ulong value)
        {
            Span<byte> bytes = stackalloc byte[8];
            BinaryPrimitives.WriteUInt64BigEndian(bytes, value);
            file.Write(bytes);
        }
        Write((ulong)0x716f6166 << 32 | (uint)length);
        var scales = new int[channels];
        for (var frame = 0; frame < length; frame += FrameLength)
        {
            var frameLength = Math.Min(FrameLength, length - frame);
            // Rounds up: 45 samples take 3 slices.
            var slices = (frameLength + SliceLength - 1) / SliceLength;
            var size = 8 + channels * (16 + slices * 8);
            // The fields are not masked, so rate must fit in 24 bits and size in 16. A full stereo
            // frame has 8 + 2 * (16 + 2048) = 4136 bytes.
            Write((ulong)channels << 56 | (ulong)rate << 32 | (ulong)frameLength << 16 | (uint)size);
            foreach (var predictor in predictors)
            {
                Write(predictor.History);
                Write(predictor.Weights);
            }
            for (var slice = 0; slice < slices; slice++)
                for (var c = 0; c < channels; c++)
                {
                    var from = frame + slice * SliceLength;
                    var part = samples[c].AsSpan(from, Math.Min(SliceLength, length - from));
                    Write(EncodeSlice(part, ref predictors[c], ref scales[c]));
                }
        }
        return file.ToArray();
    }

    /// <summary>
    /// Tries all 16 scale factors, each on its own copy of the predictor, and keeps the one with
    /// the least error. The winner's final state goes back through the ref parameters for the next
    /// slice of this channel.
    /// </summary>
    private static ulong EncodeSlice(ReadOnlySpan<short> part, ref Predictor predictor, ref int lastScale)
    {
        var best = long.MaxValue;
        ulong bestSlice = 0;
        Predictor bestEnd = predictor;
        var bestScale = 0;
        for (var i = 0; i < 16; i++)
        {
            // The factor of the slice before goes first: if it fits again, its low error lets the
            // other trials break off early. It also wins a tie.
            var scale = (i + lastScale) & 15;
            var state = predictor;
            var slice = (ulong)scale;
            long error = 0;
            foreach (var sample in part)
            {
                var predicted = state.Next;
                var steps = (double)(sample - predicted) / ScaleFactors[scale];
                var nearest = (int)Math.Clamp(Math.Round(steps, MidpointRounding.AwayFromZero), -8, 8);
                var step = StepFor[nearest + 8];
                var residual = Dequantised[scale, step];
                var decoded = Math.Clamp(predicted + residual, short.MinValue, short.MaxValue);
                long difference = sample - decoded;
                error += difference * difference + Restlessness(state);
                if (error >= best)
                    break;
                state.Update(decoded, residual);
                slice = slice << 3 | (uint)step;
            }
            if (error >= best)
                continue;
            (best, bestEnd, bestScale) = (error, state, scale);
            // A full slice has 4 + 20 * 3 = 64 bits. A short one is moved up so that its residuals
            // start at the same bit: 5 samples shift by 45.
            bestSlice = slice << 3 * (SliceLength - part.Length);
        }
        predictor = bestEnd;
        lastScale = bestScale;
        return bestSlice;
    }

    /// <summary>Large weights make the predictor unstable; choices that lead there are punished.</summary>
    private static long Restlessness(in Predictor p)
    {
        var sum = (long)p.W0 * p.W0 + (long)p.W1 * p.W1 + (long)p.W2 * p.W2 + (long)p.W3 * p.W3;
        // The penalty starts when the root of sum reaches 24576, three quarters of the 32768 at
        // which a weight no longer fits the 16 bits of a frame header.
        var excess = Math.Max(0, (sum >> 18) - 0x8ff);
        return excess * excess;
    }

    public static short[][] Decode(byte[] file, out int rate)
    {
        var at = 0;
        ulong Read() => BinaryPrimitives.ReadUInt64BigEndian(file.AsSpan((at += 8) - 8, 8));
        var head = Read();
        if (head >> 32 != 0x716f6166)
            throw new InvalidDataException("Not a QOA file.");
        int length = (int)(uint)head, channels = file[8];
        // Looks into the first frame header without moving at, because the loop reads that header
        // again.
        rate = (int)(BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(8)) & 0xffffff);
        var samples = Enumerable.Range(0, channels).Select(_ => new short[length]).ToArray();
        var predictors = new Predictor[channels];
        // Goes on by full frames, so only the last one may be shorter than 5120 samples.
        for (var frame = 0; frame < length; frame += FrameLength)
        {
            var frameLength = (int)(Read() >> 16 & 0xffff);
            for (var c = 0; c < channels; c++)
                predictors[c] = Predictor.Unpack(Read(), Read());
            for (var from = frame; from < frame + frameLength; from += SliceLength)
                for (var c = 0; c < channels; c++)
                {
                    var slice = Read();
                    var scale = (int)(slice >> 60);
                    for (var i = from; i < Math.Min(from + SliceLength, frame + frameLength); i++)
                    {
                        // The next residual sits just below the 4 bits of the scale factor, and
                        // the shift at the end of the loop brings up the one after it. That
                        // overwrites the factor, which is why it is read beforehand.
                        var residual = Dequantised[scale, (int)(slice >> 57) & 7];
                        var sample = Math.Clamp(predictors[c].Next + residual, short.MinValue, short.MaxValue);
                        predictors[c].Update(sample, residual);
                        samples[c][i] = (short)sample;
                        slice <<= 3;
                    }
                }
        }
        return samples;
    }
}
