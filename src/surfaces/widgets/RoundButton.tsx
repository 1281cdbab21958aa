import { Box, Picture } from '@/platform/widgets';

type RoundButtonProps = {
  /** Without `label` and `opens`, a tap goes to the box around the button. */
  label?: string;
  opens?: string;
  size: number;
  color: `#${string}`;
  mark: string;
  markSize: number;
  marginLeft?: number;
};

export const RoundButton = ({
  size,
  color,
  mark,
  markSize,
  marginLeft = 0,
  ...tap
}: RoundButtonProps) => (
  <Box
    {...tap}
    style={{
      width: size,
      height: size,
      borderRadius: size / 2,
      marginLeft,
      backgroundColor: color,
      alignItems: 'center',
      justifyContent: 'center',
    }}
  >
    <Picture svg={mark} width={markSize} height={markSize} />
  </Box>
);
